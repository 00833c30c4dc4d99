using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tells of progress in a quest.</summary>
public class PopupHudMessageBoxQuestProgress : PassingNotice
{
    const string MsgKey = "la_msg";
    const float Seconds = 2, Wait = 1;

    int _questId;

    public static PopupHudMessageBoxQuestProgress? Show(string? message, int questId = 0) => Show(() => message, questId);

    /// <param name="message">asked for when it shows</param>
    /// <param name="questId">An earlier count of the same quest that still waits gives its place.</param>
    public static PopupHudMessageBoxQuestProgress? Show(Func<string?> message, int questId = 0)
    {
        var waiting = UIManager.Instance.GetUIList().OfType<PopupHudMessageBoxQuestProgress>().FirstOrDefault(box => questId != 0 && box._questId == questId && !box.IsShow);
        if (waiting != null)
        {
            waiting.Write(() => waiting.SetBox(message()));
            return waiting;
        }
        var box = UIManager.Instance.CreateUI<PopupHudMessageBoxQuestProgress>();
        if (box == null)
            return null;
        box._questId = questId;
        box.Write(() => box.SetBox(message()));
        box.SetTextColor(Color.White);
        box.SetTextSize(PopupHudMessageBox.defaultSize);
        UIManager.AddStackableUI(box, Seconds, Wait);
        return box;
    }

    public void SetBox(string? message) => SetLabel(MsgKey, message);
    public void SetTextColor(Color color) => SetLabelColor(MsgKey, color);
    public void SetTextColor(eFontColor color) => SetTextColor(UIAssist.ColorTypeToColor(color));

    public void SetTextSize(int size)
    {
        var label = GetUIEventObject<Label>(MsgKey);
        if (label != null)
            label.FontSize = PopupHudMessageBox.ClampSize(size);
    }
}
