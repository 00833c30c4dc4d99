/*
 * Holds one row of the character creation table, which LoaderLobbyModel keys by characterID. It
 * has no logic, and each model name may be null, so users must allow for a missing one.
 */
namespace VYRShareLib;

/// <summary>The models of a class in character creation: body, hair and weapons for three sets of armour.</summary>
[TableRecord, CsvRecord]
public partial class LobbyModelData
{
    [Index(0), RefersTo("BaseData.characterId")] public virtual int characterID { get; set; }
    /// <summary>
    /// The last digits tell the set of armour: lobbyModel01 belongs with hairModel01,
    /// weaponModel_L01 and weaponModel_R01.
    /// </summary>
    [Index(1)] public virtual string? lobbyModel00 { get; set; }
    [Index(2)] public virtual string? lobbyModel01 { get; set; }
    [Index(3)] public virtual string? lobbyModel02 { get; set; }
    [Index(4)] public virtual string? hairModel00 { get; set; }
    [Index(5)] public virtual string? hairModel01 { get; set; }
    [Index(6)] public virtual string? hairModel02 { get; set; }
    [Index(7)] public virtual string? weaponModel_L00 { get; set; }
    [Index(8)] public virtual string? weaponModel_L01 { get; set; }
    [Index(9)] public virtual string? weaponModel_L02 { get; set; }
    [Index(10)] public virtual string? weaponModel_R00 { get; set; }
    [Index(11)] public virtual string? weaponModel_R01 { get; set; }
    [Index(12)] public virtual string? weaponModel_R02 { get; set; }
}
