namespace VYRClient;

public partial class UIManager
{
    /// <summary>Popups that <see cref="AllHide"/> only makes transparent, so that they can reappear when a window closes.</summary>
    static readonly Type[] OnlyFaded = [typeof(PopupHudRestart)];

    /// <summary>Whether the HUD is visible and no window or popup covers the game.</summary>
    public bool IsGameInFront => GetUIPanel(eUIPanelType.Widget) is { Alpha: > 0 } && !uiStack.Exists(static id => CoversGame(GetUI(id)));

    static bool CoversGame(UIBase? ui) => ui is { IsShow: true } and not (WidgetHudChatExpand or UIPopup { LeavesGameInFront: true });

    static void HideTopBar() => PopupTopbar.HideTopBar();

    public void HideStack(int id) => PopupTopbar.HideTopBar(id);

    public void PlayNpcTalkSoundEffect(int effectId)
    {
        if (Find<WidgetHudBtn>() is { } buttons)
            buttons.PlayNpcTalkSoundEffect(effectId);
    }

    public void PlayGeneralUISoundEffect(int effectId)
    {
        if (Find<WidgetHudBtn>() is { } buttons)
            buttons.PlaySoundEffect(effectId);
    }

    public void StopGeneralUISoundEffect(int effectId)
    {
        if (Find<WidgetHudBtn>() is { } buttons)
            buttons.StopSoundEffect(effectId);
    }
}
