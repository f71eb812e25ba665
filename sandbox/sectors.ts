/** The city's parking sectors. */
export const sectors = ['E10', 'E11', 'E12', 'E14', 'E16', 'E18', 'W14', 'W15', 'W22', 'W57'];
