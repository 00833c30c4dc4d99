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

    /// <summary>Lines of at most twenty characters; only a longer word is broken inside.</summary>
    public static string InputCarriageReturn(string msg)
    {
        msg = msg.Trim();
        var lines = new List<string>();
        int start = 0;
        while (msg.Length - start > lineLimitChar)
        {
            int end = start + lineLimitChar, space = msg.LastIndexOf(' ', end, lineLimitChar);
            if (space > 0)
                end = space;
            else if (char.IsLowSurrogate(msg[end]))
                end--;
            lines.Add(msg[start..end]);
            for (start = end; msg[start] == ' ';)
                start++;
        }
        return string.Join('\n', [.. lines, msg[start..]]);
    }

    public void SetChatBox(string msg, Action? finishAction, bool isUserChat)
    {
        string plain = Markup.Strip(msg);
        chatText.Text = isUserChat ? InputCarriageReturn(plain) : plain;
        chatImage.SetSize(MathF.Max(LeastWidth, chatText.Width + 2 * PaddingAcross), chatText.Height + 2 * PaddingUp);
        chatText.Transform.LocalPosition = chatImage.Transform.LocalPosition with { Y = chatImage.Transform.LocalPosition.Y + PaddingUp };
        Begin(finishAction);
    }

    protected override void SetupEvents() => (chatText, chatImage) = (Child<Label>("lbl_chat"), Child<Sprite>("spr_chat"));
    protected override void Init() => SetupCurrentLanguageFont(chatText);
}
