using Engine;

namespace VYRClient;

/// <summary>A game master's message to all players of a server group.</summary>
public class GMMsg
{
    public string? msg;
    public Color fontColor;
    public int fontSize;

    /// <summary>Seconds for which the message is shown.</summary>
    public float showTime;
}
