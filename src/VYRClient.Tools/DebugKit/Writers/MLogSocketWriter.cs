namespace Dowlit;

/// <summary>Placeholder that sends nothing, for log settings that contain a LogSocketWriter.</summary>
public class MLogSocketWriter : MLogWriter
{
    public string? ip;
    public int port;
}
