using System.Text;
using Engine;

namespace VYRClient;

/// <summary>Shows a chat line in a bubble of fitting size.</summary>
public class WorldChatBox : SpeechBubble
{
    const int lineLimitChar = 20;
    const float PaddingAcross = 20, PaddingUp = 12, LeastWidth = 64;

    Label chatText = null!;
    Sprite chatImage = null!;

    public string Text => chatText.Text;

    public static void CreateWorldChatBoxPool() => CreatePool<WorldChatBox>(1, "ui/world/WorldChatBox");

    /// <summary>Breaks a text into lines of at most <see cref="lineLimitChar"/> characters, even inside words.</summary>
    public static string InputCarriageReturn(string msg)
    {
        if (msg.Length <= lineLimitChar)
            return msg;
        var lines = new StringBuilder();
        var rest = msg.AsSpan();
        // Adds a break after every full line, even after the last one.
        while (rest.Length >= lineLimitChar)
        {
            var splitsPair = rest.Length > lineLimitChar && char.IsLowSurrogate(rest[lineLimitChar]);
            var length = splitsPair ? lineLimitChar - 1 : lineLimitChar;
            lines.Append(rest[..length]).Append('\n');
            rest = rest[length..];
        }
        return lines.Append(rest).ToString();
    }

    public void SetChatBox(string msg, Action? finishAction, bool isUserChat)
    {
        var plain = Markup.Strip(msg);
        // Breaks only players' texts into short lines.
        chatText.Text = isUserChat ? InputCarriageReturn(plain) : plain;
        chatImage.SetSize(MathF.Max(LeastWidth, chatText.Width + 2 * PaddingAcross), chatText.Height + 2 * PaddingUp);
        chatText.Transform.LocalPosition = chatImage.Transform.LocalPosition with { Y = chatImage.Transform.LocalPosition.Y + PaddingUp };
        Begin(finishAction);
    }

    /// <summary>Returns the bubble's area on the screen, in fractions of the screen's height.</summary>
    public Rect Area(Camera camera)
    {
        var origin = camera.WorldToViewport(Transform.Position);
        var unit = camera.ScreenFraction(Transform.Position, Transform.WorldScale.Y);
        var width = chatImage.Width * unit;
        return new Rect(origin.X * Screen.Aspect - width / 2, origin.Y + chatImage.Transform.LocalPosition.Y * unit, width, chatImage.Height * unit);
    }

    protected override void SetupEvents()
    {
        chatText = Child<Label>("lbl_chat");
        chatImage = Child<Sprite>("spr_chat");
    }

    protected override void Init() => SetupCurrentLanguageFont(chatText);
}
