/*
 * Counts wishes and rewards for one event, both from 0 on construction.
 */
namespace VYRShareLib;

/// <summary>The character's progress in one wish event.</summary>
[WireRecord(102)]
public partial class UserCharacterWishEvent
{
    [Wire(1)] public virtual int id { get; set; }
    [Wire(2)] public virtual int rewardCount { get; set; }
    [Wire(3)] public virtual int wishCount { get; set; }

    public UserCharacterWishEvent() => Init();

    /// <summary>
    /// Leaves id as it is, so a reset record still names its event.
    /// </summary>
    public virtual void Init()
    {
        rewardCount = 0;
        wishCount = 0;
    }
}
