namespace VYRClient;

/// <summary>Counts down while fighters are still let in.</summary>
public class WidgetColosseumWaitng : ColosseumWaitingNotice
{
    protected override string CountdownKey => "Colosseum_EntryTimePopupDesc";
}
