/*
 * Plain row that LoaderAlliance reads from allianceMemberTable and keys by id; its buff and reward
 * are references into other tables.
 */
namespace VYRShareLib;

/// <summary>A kind of alliance member, with its buff and reward.</summary>
[TableRecord]
public partial class AllianceMemberData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), TextKey] public virtual string? allianceMemberName { get; set; }
    /// <summary>
    /// A short, so ids above 32767 do not fit.
    /// </summary>
    [Index(2), RefersTo("StatusEffect.id")] public virtual short buffSkill { get; set; }
    [Index(3), RefersTo("RewardData.rewardGroupId")] public virtual short rewardGroupId { get; set; }
    [Index(4)] public virtual short battlefieldOrders { get; set; }
    [Index(5)] public virtual short siegeOrders { get; set; }
}
