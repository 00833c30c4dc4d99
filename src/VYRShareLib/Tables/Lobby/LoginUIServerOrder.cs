namespace VYRShareLib;

/// <summary>A group of servers in the list of the login window.</summary>
[TableRecord]
public class LoginUIServerOrder
{
    [Index(0)] public virtual string? serverName { get; set; }
    [Index(1)] public virtual bool endLine { get; set; } // the next group of servers starts a new line
}
