import android.os.Bundle;
import android.webkit.WebSettings;
import androidx.activity.EdgeToEdge;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        EdgeToEdge.enable(this);
    }

    /**
     * Turns the phone's text zoom into the page's font size, so that lines and fields grow too. Enlarged text alone
     * would outgrow them.
     */
    @Override
    protected void load() {
        super.load();
        WebSettings settings = bridge.getWebView().getSettings();
        settings.setDefaultFontSize(Math.round(settings.getDefaultFontSize() * settings.getTextZoom() / 100f));
        settings.setTextZoom(100);
    }
}
