using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A notice about progress in a quest.</summary>
public class PopupHudMessageBoxQuestProgress : QueuedNotice
{
    const string MsgKey = "la_msg";
    const float Seconds = 2, Wait = 1;

    public static PopupHudMessageBoxQuestProgress? Show(string? message)
    {
        var box = UIManager.Instance.CreateUI<PopupHudMessageBoxQuestProgress>();
        if (box == null)
            return null;
        box.SetBox(message);
        box.SetTextColor(Color.White);
        box.SetTextSize(PopupHudMessageBox.defaultSize);
        // Show the notice after those that are already queued.
        UIManager.AddStackableUI(box, Seconds, Wait);
        return box;
    }

    public void SetBox(string? message) => SetLabel(MsgKey, message);
    public void SetTextColor(Color color) => SetLabelColor(MsgKey, color);
    [PublicAPI] public void SetTextColor(eFontColor color) => SetTextColor(UIAssist.ColorTypeToColor(color));

    public void SetTextSize(int size)
    {
        var label = GetUIEventObject<Label>(MsgKey);
        if (label != null)
            label.FontSize = PopupHudMessageBox.ClampSize(size);
    }
}
