package APP_ID;

import android.content.Intent;
import android.content.pm.PackageInfo;
import android.os.Build;
import android.os.Bundle;
import android.webkit.WebView;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    /** Capacitor lets these and newer ones draw the page behind the clock and the buttons of the phone. */
    private static final int FIRST_BEHIND_BARS = 140;

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        if (savedInstanceState != null || wasOpenedBefore(getIntent())) {
            // What first opened the app, such as a tapped notification, would lead to the same page once more.
            setIntent(new Intent());
        }
        super.onCreate(savedInstanceState);
        if (webViewVersion() < FIRST_BEHIND_BARS) {
            getTheme().applyStyle(R.style.OldWebView, true);
        }
    }

    /** The list of recent apps opens an app that has ended by what it was opened with the last time. */
    private static boolean wasOpenedBefore(Intent intent) {
        return (intent.getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
    }

    private static int webViewVersion() {
        // Android 7 can't tell, and has none of the newer ones.
        PackageInfo webView = Build.VERSION.SDK_INT < Build.VERSION_CODES.O ? null : WebView.getCurrentWebViewPackage();
        return webView == null || webView.versionName == null ? 0 : Integer.parseInt(webView.versionName.split("\\.")[0]);
    }
}
