namespace VYRShareLib;

/// <summary>Tickets that the n-th entry of a day costs.</summary>
[TableRecord]
public class TicketConsume
{
    [Index(0)] public virtual short enterCount { get; set; }
    [Index(1)] public virtual short ticketCount { get; set; }
}
