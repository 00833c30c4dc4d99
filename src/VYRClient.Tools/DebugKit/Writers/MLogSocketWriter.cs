namespace Dowlit;

/// <summary>The settings may name it; it sends nothing.</summary>
public class MLogSocketWriter : MLogWriter
{
    public string? ip;
    public int port;
}
