export enum HttpStatusCode {
  Ok = 200,
  Unauthorized = 401,
  Forbidden = 403,
  InternalServerError = 500,
  ServiceUnavailable = 503,
}
