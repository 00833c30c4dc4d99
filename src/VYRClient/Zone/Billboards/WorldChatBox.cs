using Engine;

namespace VYRClient;

/// <summary>A line of talk in a bubble that fits it.</summary>
public class WorldChatBox : WorldBubble
{
    const int lineLimitChar = 20;
    const float PaddingAcross = 20, PaddingUp = 12, LeastWidth = 64;

    Label chatText = null!;
    Sprite chatImage = null!;

    public string Text => chatText.Text;

    public static void CreateWorldChatBoxPool() => CreatePool<WorldChatBox>(1, "ui/world/WorldChatBox");

    /// <summary>Breaks after every twentieth character, also inside words.</summary>
    public static string InputCarriageReturn(string msg)
    {
        if (msg.Length <= lineLimitChar)
            return msg;
        for (int at = msg.Length / lineLimitChar * lineLimitChar; at > 0; at -= lineLimitChar)
            msg = msg.Insert(at < msg.Length && char.IsLowSurrogate(msg[at]) ? at - 1 : at, "\n");
        return msg;
    }

    public void SetChatBox(string msg, Action? finishAction, bool isUserChat)
    {
        string plain = Markup.Strip(msg);
        // A break at the very end would show as an empty line.
        chatText.Text = isUserChat ? InputCarriageReturn(plain).TrimEnd('\n') : plain;
        chatImage.SetSize(MathF.Max(LeastWidth, chatText.Width + 2 * PaddingAcross), chatText.Height + 2 * PaddingUp);
        chatText.Transform.LocalPosition = chatImage.Transform.LocalPosition with { Y = chatImage.Transform.LocalPosition.Y + PaddingUp };
        Begin(finishAction);
    }

    protected override void SetupEvents() => (chatText, chatImage) = (Child<Label>("lbl_chat"), Child<Sprite>("spr_chat"));
    protected override void Init() => SetupCurrentLanguageFont(chatText);
}
