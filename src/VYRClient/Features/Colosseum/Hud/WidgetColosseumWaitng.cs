namespace VYRClient;

/// <summary>Counts down the time in which players can still enter.</summary>
public class WidgetColosseumWaitng : ColosseumWaitingNotice
{
    protected override string CountdownKey => "Colosseum_EntryTimePopupDesc";
}
