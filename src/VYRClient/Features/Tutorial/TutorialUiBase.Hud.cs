namespace VYRClient;

public abstract partial class TutorialUiBase
{
    /// <summary>A tutorial that a new level opens leaves them on the screen.</summary>
    static readonly Type[] Celebrations = [typeof(WidgetLevelUp), typeof(PopupLevelupState)];

    public void CloseWidgetMenu()
    {
        if (UIManager.Find<WidgetMenu>() is { } menu)
            menu.OnBtnClose();
    }
}
