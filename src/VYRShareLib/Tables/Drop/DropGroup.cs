/*
 * Holds one drop table row, which LoaderDropItem keeps by Id and looks up when a monster dies or a
 * cheat asks for its drops. GetDropItems walks the slots through GetSlot and rolls each one
 * separately, so one kill can yield items from several groups. A slot that succeeds only opens its
 * item group, whose items are then rolled one by one.
 */
namespace VYRShareLib;

/// <summary>Drops of a monster or field object: up to eight item groups, each with its chance in millionths.</summary>
[TableRecord]
public class DropGroup
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1), RefersTo("DropItemGroup.dropItemGroupId")] public virtual int dropItemGroupId1 { get; set; }
    /// <summary>
    /// With 0 the slot never drops, whatever the bonus. Otherwise the bonus raises it in
    /// proportion: 250,000 with a bonus of 100 percent becomes 500,000, which is half of all draws.
    /// </summary>
    [Index(2)] public virtual int probability1 { get; set; }
    [Index(3), RefersTo("DropItemGroup.dropItemGroupId")] public virtual int dropItemGroupId2 { get; set; }
    [Index(4)] public virtual int probability2 { get; set; }
    [Index(5), RefersTo("DropItemGroup.dropItemGroupId")] public virtual int dropItemGroupId3 { get; set; }
    [Index(6)] public virtual int probability3 { get; set; }
    [Index(7), RefersTo("DropItemGroup.dropItemGroupId")] public virtual int dropItemGroupId4 { get; set; }
    [Index(8)] public virtual int probability4 { get; set; }
    [Index(9), RefersTo("DropItemGroup.dropItemGroupId")] public virtual int dropItemGroupId5 { get; set; }
    [Index(10)] public virtual int probability5 { get; set; }
    [Index(11), RefersTo("DropItemGroup.dropItemGroupId")] public virtual int dropItemGroupId6 { get; set; }
    [Index(12)] public virtual int probability6 { get; set; }
    [Index(13), RefersTo("DropItemGroup.dropItemGroupId")] public virtual int dropItemGroupId7 { get; set; }
    [Index(14)] public virtual int probability7 { get; set; }
    [Index(15), RefersTo("DropItemGroup.dropItemGroupId")] public virtual int dropItemGroupId8 { get; set; }
    [Index(16)] public virtual int probability8 { get; set; }

    /// <summary>
    /// Has to match the cases in GetSlot, because the drop loops count up to it. A slot number
    /// without a case gives id 0 and chance 0.
    /// </summary>
    public const int SlotCount = 8;

    /// <param name="slot">1 to <see cref="SlotCount"/></param>
    public (int ItemGroupId, int Probability) GetSlot(int slot) =>
        slot switch
        {
            1 => (dropItemGroupId1, probability1),
            2 => (dropItemGroupId2, probability2),
            3 => (dropItemGroupId3, probability3),
            4 => (dropItemGroupId4, probability4),
            5 => (dropItemGroupId5, probability5),
            6 => (dropItemGroupId6, probability6),
            7 => (dropItemGroupId7, probability7),
            8 => (dropItemGroupId8, probability8),
            _ => default,
        };
}
