/*
 * Ties an NPC's character id to the effect that is played as its voice, with one SoundType for
 * each row.
 */
namespace VYRShareLib;

/// <summary>Voice of an NPC when its window opens.</summary>
[TableRecord]
public partial class NPCSoundInfo
{
    public enum SoundType
    {
        /// <summary>
        /// Starts at 1, so a row whose soundType was left at 0 does not count as ShopOpen.
        /// </summary>
        ShopOpen = 1,
    }

    [Index(100), RefersTo("BaseData.characterId")] public virtual int charID { get; set; }
    [Index(101)] public virtual SoundType soundType { get; set; }
    [Index(102), RefersTo("EffectData.id")] public virtual int soundEffectID { get; set; }
}
