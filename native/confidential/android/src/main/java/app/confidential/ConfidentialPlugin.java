package app.confidential;

import android.content.ClipData;
import android.content.ClipDescription;
import android.content.ClipboardManager;
import android.content.Context;
import android.os.Build;
import android.os.Handler;
import android.os.Looper;
import android.os.PersistableBundle;
import android.text.TextUtils;
import com.getcapacitor.*;
import com.getcapacitor.annotation.CapacitorPlugin;

/** Copies a confidential text, and removes it from the clipboard after a while. */
@CapacitorPlugin(name = "Confidential")
public class ConfidentialPlugin extends Plugin {

    private static final String LABEL = "confidential";
    private final Handler handler = new Handler(Looper.getMainLooper());
    private final Runnable forget = this::forget;
    private boolean isOverdue;

    @Override
    protected void handleOnResume() {
        // The app can only read the clipboard a moment after it resumes.
        if (isOverdue) handler.postDelayed(forget, 1000);
    }

    @PluginMethod
    public void copy(PluginCall call) {
        ClipData clip = ClipData.newPlainText(LABEL, call.getString("text", ""));
        PersistableBundle extras = new PersistableBundle();
        // Makes the phone's preview show dots in place of the text.
        extras.putBoolean("android.content.extra.IS_SENSITIVE", true);
        clip.getDescription().setExtras(extras);
        clipboard().setPrimaryClip(clip);
        isOverdue = false;
        handler.removeCallbacks(forget);
        handler.postDelayed(forget, call.getInt("seconds", 0) * 1000L);
        call.resolve();
    }

    private void forget() {
        ClipDescription clip = clipboard().getPrimaryClipDescription();
        // The clipboard can't be read while another app is in the foreground.
        isOverdue = clip == null;
        // Something else may have been copied since.
        if (clip == null || !TextUtils.equals(LABEL, clip.getLabel())) return;
        if (Build.VERSION.SDK_INT >= 28) clipboard().clearPrimaryClip();
        else clipboard().setPrimaryClip(ClipData.newPlainText("", ""));
    }

    private ClipboardManager clipboard() {
        return (ClipboardManager) getContext().getSystemService(Context.CLIPBOARD_SERVICE);
    }
}
