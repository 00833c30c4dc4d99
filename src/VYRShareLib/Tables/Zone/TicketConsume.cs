namespace VYRShareLib;

/// <summary>How many tickets the n-th entry of a day takes.</summary>
[TableRecord]
public class TicketConsume
{
    [Index(0)] public virtual short enterCount { get; set; }
    [Index(1)] public virtual short ticketCount { get; set; }
}
