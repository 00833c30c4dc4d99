namespace VYRClient;

/// <summary>Tells who has stayed behind the gate that he will be fetched.</summary>
public class WidgetColosseumWaitngTeleport : ColosseumWaitingNotice
{
    protected override string? CountdownKey => null;
}
