namespace Dowlit;

/// <summary>Sends nothing. It exists because settings may name it.</summary>
public class MLogSocketWriter : MLogWriter
{
    public string? ip;
    public int port;
}
