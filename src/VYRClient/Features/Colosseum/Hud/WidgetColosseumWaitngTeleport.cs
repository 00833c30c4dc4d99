namespace VYRClient;

/// <summary>Tells players who are still in the waiting room that they will be teleported.</summary>
public class WidgetColosseumWaitngTeleport : ColosseumWaitingNotice
{
    protected override string? CountdownKey => null;
}
