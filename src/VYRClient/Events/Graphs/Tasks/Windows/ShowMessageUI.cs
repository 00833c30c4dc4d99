using Engine;

namespace VYRClient;

/// <summary>Shows a toast.</summary>
public class ShowMessageUI : HidingTask
{
    public Parameter<string> message = "";

    /// <summary>Whether the texts are localization keys.</summary>
    public bool localize;
    public Parameter<float> showTime = 0, delay = 0;
    public bool waitForShowTime;

    bool uiShow;
    float lifeTime;

    protected virtual void ShowMessage() => PopupHudMessageBox.Show(Text(message), showTime.Value, delayTime: 0);

    protected string Text(Parameter<string> text) => (localize ? Localization.Get(text.Value) : text.Value) ?? "";

    protected override void OnExecute()
    {
        uiShow = false;
        lifeTime = delay.Value + showTime.Value;
        base.OnExecute();
    }

    protected override void OnUpdate()
    {
        if (ElapsedTime < delay.Value)
            return;
        if (!uiShow)
            ShowMessage();
        uiShow = true;
        // Ends the task when the message's time is over, or at once if waitForShowTime is false.
        if (!waitForShowTime || ElapsedTime >= lifeTime)
            ShowCharactersAndEnd();
    }
}
