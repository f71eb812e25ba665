import Capacitor
import UIKit
import UserNotifications

@main
class AppDelegate: UIResponder, UIApplicationDelegate, UNUserNotificationCenterDelegate {
    /// The tapped notification that has started the app, until Capacitor listens.
    private var earlyTap: UNNotificationResponse?

    func application(
        _ application: UIApplication,
        didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]?
    ) -> Bool {
        keepDataOnThisPhone()
        // Only who listens when the launch ends hears of that notification. Capacitor takes this place with its first view.
        UNUserNotificationCenter.current().delegate = self
        NotificationCenter.default.addObserver(
            self,
            selector: #selector(handOnEarlyTap),
            name: .capacitorViewDidAppear,
            object: nil
        )
        return true
    }

    func userNotificationCenter(
        _ center: UNUserNotificationCenter,
        didReceive response: UNNotificationResponse,
        withCompletionHandler completionHandler: @escaping () -> Void
    ) {
        earlyTap = response
        handOnEarlyTap()
        completionHandler()
    }

    @objc private func handOnEarlyTap() {
        let center = UNUserNotificationCenter.current()
        guard let tap = earlyTap, let router = center.delegate as? NotificationRouter else { return }
        earlyTap = nil
        router.userNotificationCenter(center, didReceive: tap, withCompletionHandler: {})
    }

    func application(
        _ application: UIApplication,
        configurationForConnecting session: UISceneSession,
        options: UIScene.ConnectionOptions
    ) -> UISceneConfiguration {
        let configuration = UISceneConfiguration(name: "Default Configuration", sessionRole: session.role)
        configuration.delegateClass = SceneDelegate.self
        return configuration
    }

    func application(
        _ application: UIApplication,
        didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data
    ) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(
        _ application: UIApplication,
        didFailToRegisterForRemoteNotificationsWithError error: Error
    ) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }

    /// The web view keeps the sign-in below "Library". Neither a backup nor a new phone may hold it.
    private func keepDataOnThisPhone() {
        let files = FileManager.default
        let library = files.urls(for: .libraryDirectory, in: .userDomainMask).first
        let folders = [
            files.urls(for: .documentDirectory, in: .userDomainMask).first,
            files.urls(for: .applicationSupportDirectory, in: .userDomainMask).first,
            library?.appendingPathComponent("WebKit", isDirectory: true),
        ]
        for case var folder? in folders {
            try? files.createDirectory(at: folder, withIntermediateDirectories: true)
            var values = URLResourceValues()
            values.isExcludedFromBackup = true
            try? folder.setResourceValues(values)
        }
    }
}
