package APP_ID;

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
        super.onCreate(savedInstanceState);
        if (webViewVersion() < FIRST_BEHIND_BARS) {
            getTheme().applyStyle(R.style.OldWebView, true);
        }
    }

    private static int webViewVersion() {
        // Android 7 can't tell, and has none of the newer ones.
        PackageInfo webView = Build.VERSION.SDK_INT < Build.VERSION_CODES.O ? null : WebView.getCurrentWebViewPackage();
        return webView == null || webView.versionName == null ? 0 : Integer.parseInt(webView.versionName.split("\\.")[0]);
    }
}
