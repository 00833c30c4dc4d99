/*
 * Gathers two sets of facts from table rows, the targets that exist and the targets that quests
 * and collections name, and reports each named one that no row defines. TableStep passes every
 * table that is read to Add, and asks for FindMistakes only afterwards, because a quest may be
 * read before the table of its target.
 */
using VYRShareLib;

namespace Builder.Tables;

/// <summary>Finds quests and collections whose target does not exist. The row's type decides the target's table.</summary>
sealed class TargetCheck
{
    /// <summary>The id that means any target.</summary>
    public const int Any = 999;

    /// <summary>
    /// Part of each key, because ids are unique only within a kind: character 50 does not satisfy a
    /// quest that needs item 50.
    /// </summary>
    enum Kind { Character, Item, Place, Talk }

    readonly HashSet<(Kind, long)> _existing = [];
    /// <summary>
    /// A list rather than a set, so that two rows with the same missing target each get a message
    /// with their own place.
    /// </summary>
    readonly List<(Kind Kind, long Id, string Place)> _named = [];

    public void Add(TableRows table)
    {
        for (var i = 0; i < table.Rows.Length; i++)
        {
            var row = table.Rows.GetValue(i)!;
            if (TargetDefinedBy(row) is { } target)
                _existing.Add(target);
            foreach (var (kind, id) in TargetsNamedBy(row))
                _named.Add((kind, id, table.PlaceOf(i)));
        }
    }

    static (Kind, long)? TargetDefinedBy(object row) => row switch
    {
        BaseData character => (Kind.Character, character.characterId),
        ItemData item => (Kind.Item, item.itemId),
        AreaTriggerData place => (Kind.Place, place.Id),
        NPCTalkTriggerData talk => (Kind.Talk, talk.Id),
        _ => null,
    };

    /// <summary>
    /// One row can name several targets: an NpcInteraction quest needs both its character and its
    /// talk. A collection without ids names none.
    /// </summary>
    static IEnumerable<(Kind, long)> TargetsNamedBy(object row) => row switch
    {
        QuestData { questType: eQuestType.Hunt } quest => [(Kind.Character, quest.completeId)],
        QuestData { questType: eQuestType.NpcInteraction } quest => [(Kind.Character, quest.completeId), (Kind.Talk, quest.completeValue)],
        QuestData { questType: eQuestType.TriggerArea } quest => [(Kind.Place, quest.completeId)],
        QuestData { questType: eQuestType.GetItemId or eQuestType.GetQuestItem or eQuestType.Collection or eQuestType.UseItem } quest => [(Kind.Item, quest.completeId)],
        CollectionData { collectionType: eCollectionType.Item } collection => (collection.collectionId ?? []).Select(id => (Kind.Item, (long)id)),
        CollectionData { collectionType: eCollectionType.Monster } collection => (collection.collectionId ?? []).Select(id => (Kind.Character, (long)id)),
        _ => [],
    };

    /// <summary>
    /// Any is skipped for all kinds, so a quest with completeId 999 passes without a row 999.
    /// </summary>
    public IEnumerable<string> FindMistakes() => _named.Where(named => named.Id != Any && !_existing.Contains((named.Kind, named.Id)))
        .Select(named => $"{named.Place}: there is no {named.Kind.ToString().ToLowerInvariant()} {named.Id}");
}
