namespace VYRClient;

/// <summary>A rune panel with fixed values. Its upgrade buttons do nothing. Unused: <see cref="PopupStatRuneUp"/> raises runes.</summary>
public class PopupRune : UIPopup1
{
    public enum eRuneTab { LevelUp, GradeUp }

    public eRuneTab runeTab;

    public override void Refresh()
    {
        if (!IsShow)
            return;
        // Shows sample values, because no part of the game opens this panel.
        SetLabel("lbl_nextLevel", "[Lv.2]");
        SetLabel("lbl_curExp", "2");
        SetLabel("lbl_needExp", "/5");
        SetVisible("btn_levelup", runeTab == eRuneTab.LevelUp);
        SetVisible("btn_gradeup", runeTab == eRuneTab.GradeUp);
        SetVisible("btn_levelup_disable", false);
        SetVisible("btn_gradeup_disable", false);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key != "btn_close")
            return;
        UIManager.Refresh<PopupCharacterStatus>();
        Hide();
    }
}
