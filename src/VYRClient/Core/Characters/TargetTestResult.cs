namespace VYRClient;

/// <summary>Whether a target can be attacked, and otherwise why not.</summary>
public enum TargetTestResult
{
    Fail,
    Ok,
    PartyMember,
    GuildMember,
    Friendly,
    SafeArea,
}
