namespace VYRClient;

/// <summary>Whether something can be attacked, and what keeps it safe.</summary>
public enum TargetTestResult
{
    Fail,
    Ok,
    PartyMember,
    GuildMember,
    Friendly,
    SafeArea,
}
