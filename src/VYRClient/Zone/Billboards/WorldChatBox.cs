using Engine;

namespace VYRClient;

/// <summary>A line of talk in a bubble that fits it.</summary>
public class WorldChatBox : WorldBubble
{
    const int lineLimitChar = 20;
    const float PaddingAcross = 20, PaddingUp = 12, LeastWidth = 64;

    /// <summary>From the arrow to the bubble's nearer side, at least.</summary>
    const float ArrowRoom = 24;

    const float SlideRate = 8;

    Label chatText = null!;
    Sprite chatImage = null!;
    float _slide, _slideGoal;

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
        _slideGoal = 0;
        PlaceAt(0);
        Begin(finishAction);
    }

    /// <summary>Where the bubble is on the screen while it stands over its arrow, in shares of its height.</summary>
    public Rect Area(Camera camera)
    {
        var origin = camera.WorldToViewport(Transform.Position);
        float unit = camera.ScreenShare(Transform.Position, Transform.WorldScale.Y), width = chatImage.Width * unit;
        return new Rect(origin.X * Screen.Aspect - width / 2, origin.Y + chatImage.Transform.LocalPosition.Y * unit, width, chatImage.Height * unit);
    }

    /// <summary>The same where it is moving to.</summary>
    public Rect GoalArea(Camera camera)
    {
        var home = Area(camera);
        return home with { X = home.X + _slideGoal / chatImage.Width * home.Width };
    }

    /// <summary>Moves the bubble aside, by a share of its width and as far as its arrow allows.</summary>
    /// <returns>false when that is not far enough</returns>
    public bool Slide(float share)
    {
        float wanted = share * chatImage.Width, most = MathF.Max(chatImage.Width / 2 - ArrowRoom, 0);
        _slideGoal = Math.Clamp(wanted, -most, most);
        return MathF.Abs(wanted) <= most;
    }

    public override void EachFrame()
    {
        base.EachFrame();
        if (_slide != _slideGoal)
            PlaceAt(MathF.Abs(_slideGoal - _slide) < 1 ? _slideGoal : float.Lerp(_slide, _slideGoal, MathF.Min(1, Clock.SmoothDelta * SlideRate)));
    }

    void PlaceAt(float x)
    {
        _slide = x;
        chatImage.Transform.LocalPosition = chatImage.Transform.LocalPosition with { X = x };
        chatText.Transform.LocalPosition = chatText.Transform.LocalPosition with { X = x };
    }

    protected override void SetupEvents() => (chatText, chatImage) = (Child<Label>("lbl_chat"), Child<Sprite>("spr_chat"));
    protected override void Init() => SetupCurrentLanguageFont(chatText);
}
