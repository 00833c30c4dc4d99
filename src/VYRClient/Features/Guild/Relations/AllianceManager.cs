using VYRShareLib;

namespace VYRClient;

/// <summary>The player's rank and team in an alliance. No code sets the values.</summary>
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

    /// <summary>Clears the data of the previous character.</summary>
    public void Init() => userAlliance.Clear();
}
