using VYRShareLib;

namespace VYRClient;

/// <summary>The player's standing in the two unions that guilds join.</summary>
public class AllianceManager : iContents
{
    public static AllianceManager instance => ContentsManager.Get<AllianceManager>(eContentsType.Alliance)!;
    public static AllianceManager Instance => instance;

    public eAllianceMemeber memberType { get; } = eAllianceMemeber.member;
    public int teamNumber { get; }
    public int devilNumber { get; }
    public UserCharacter_Alliance userAlliance { get; } = new();
    public bool IsAllianceMaster => memberType == eAllianceMemeber.master;

    public static string GetAllianceIcon(eAllianceType type) => type switch
    {
        eAllianceType.Coral => "emblem_union_coral",
        eAllianceType.Jade => "emblem_union_jade",
        _ => "",
    };

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() => userAlliance.Clear();
}
