using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A button of a running event, such as a siege. It steps aside for the manor's display.</summary>
public class WidgetHudContentsBtn : UIVYRWidget
{
    const int Home = 0, Aside = 1, Below = 2;
    const float PhoneShift = -110, TabletShift = -93;

    public static readonly IReadOnlyList<string> contentsNames = [UIName.WIDGET_HUD_SIEGE, UIName.WIDGET_HUD_WORLD_RAID];

    bool isTablet;

    /// <param name="index">0 at home, above that shifted to the left: below lies the button of automatic play</param>
    public void AdjustPosition(int index)
    {
        if (!UIManager.IsInstall || !TryGetUIEventObject("obj_pos", out var group))
            return;
        var shift = isTablet ? TabletShift : PhoneShift;
        var scale = group.Transform.Parent!.LocalScale;
        group.Transform.LocalPosition = index switch
        {
            Home => Vector3.Zero,
            _ => new Vector3(shift / scale.X, 0, 0),
        };
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        AdjustPosition(!UIManager.Instance.IsShow(UIName.WIDGET_HUD_MANOR) ? Home : WidgetHudTime.ShownTimers().Count > 0 ? Below : Aside);
        Refresh();
    }

    protected override void OnInit() => isTablet = GameManager.IsTabletPCResolution;
}
