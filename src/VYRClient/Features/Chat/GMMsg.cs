using Engine;

namespace VYRClient;

/// <summary>What a game master tells everyone.</summary>
public class GMMsg
{
    public string? msg;
    public Color fontColor;
    public int fontSize;

    /// <summary>Seconds.</summary>
    public float showTime;
}
