using Engine;

namespace VYRClient;

/// <summary>Shows or hides the HUD. A hidden HUD stays hidden after the scripted event.</summary>
public class HUDUI : DelayedTask
{
    public bool show;
    public Parameter<float> delayTime = 0;

    protected override bool IsDue => delayTime.Value == 0 || ElapsedTime > delayTime.Value;

    protected override void Act()
    {
        var hud = UIManager.IsInstall ? UIZoneHUD.GetInstance() : null;
        if (hud == null)
            return;
        if (show)
            hud.ShowWidgetUI();
        else
            hud.HideWidgetUI();
    }
}
