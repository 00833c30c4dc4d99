using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Portrait and name of a boss that has appeared in a manor.</summary>
public class WidgetHudManorBoss : UIVYRWidget
{
    const string PortraitKey = "texture_portrait";

    WidgetHudManorBoss_BossDatas? _bossDatas;

    public static WidgetHudManorBoss? Show(int characterID, float showSeconds)
    {
        var widgetId = UIManager.Instance.ShowUI(UIName.WIDGET_HUD_MANOR_BOSS, showSeconds);
        if (UIManager.GetUI(widgetId) is not WidgetHudManorBoss widget)
            return null;
        if (DataManager.Instance.GetCharacterStatData(characterID) is { Base: { } boss })
            widget.SetLabel("lbl_name", Localization.Get(boss.name));
        widget.SetTexture(characterID);
        BossEntrance.Begin();
        return widget;
    }

    public void SetTexture(int charID)
    {
        // Finds the boss's portrait. Without a match, Find returns an empty struct, whose texture is null.
        var portrait = _bossDatas == null ? null : _bossDatas.bossDatas.Find(boss => boss.charID == charID).texture;
        SetVisible(PortraitKey, portrait is not null);
        if (portrait is not null)
            SetTexture(PortraitKey, portrait);
    }

    protected override void OnInit() => _bossDatas = GetComponent<WidgetHudManorBoss_BossDatas>();
}
