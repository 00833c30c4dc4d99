using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Portrait and name of a boss that has come into a manor.</summary>
public class WidgetHudManorBoss : UIVYRWidget
{
    const string PortraitKey = "texture_portrait";

    WidgetHudManorBoss_BossDatas? _bossDatas;

    public static WidgetHudManorBoss? Show(int characterID, float time)
    {
        if (UIManager.GetUI(UIManager.Instance.ShowUI(UIName.WIDGET_HUD_MANOR_BOSS, time)) is not WidgetHudManorBoss widget)
            return null;
        ChatManager.Instance.MakeWay(widget, time);
        if (DataManager.Instance.GetCharacterStatData(characterID) is { Base: { } boss })
            widget.SetLabel("lbl_name", Localization.Get(boss.name));
        widget.SetTexture(characterID);
        widget.StartRoutine(CoEnter(characterID));
        return widget;
    }

    public void SetTexture(int charID)
    {
        var portrait = _bossDatas == null ? null : _bossDatas.bossDatas.Find(boss => boss.charID == charID).texture;
        SetVisible(PortraitKey, portrait is not null);
        if (portrait is not null)
            SetTexture(PortraitKey, portrait);
    }

    /// <summary>The news of a boss comes a moment before him.</summary>
    static IEnumerator CoEnter(int characterID)
    {
        while (!ZoneManager.Instance.ZCCList.Any(who => who.GetCharacterAi().charId == characterID))
            yield return null;
        BossEntrance.Begin(characterID);
    }

    protected override void OnInit() => _bossDatas = GetComponent<WidgetHudManorBoss_BossDatas>();
}
