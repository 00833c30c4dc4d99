namespace VYRClient;

/// <summary>Counts down the time until the preparations for the battle begin.</summary>
public class WidgetColosseumWaitng : ColosseumWaitingNotice
{
    protected override string CountdownKey => "Colosseum_EntryTimePopupDesc";
}
