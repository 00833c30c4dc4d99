namespace VYRClient;

/// <summary>What the interface does through the HUD.</summary>
public partial class UIManager
{
    /// <summary>These become transparent where others are hidden.</summary>
    static readonly Type[] OnlyFaded = [typeof(PopupHudRestart)];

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
