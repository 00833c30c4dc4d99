using VYRShareLib;

namespace LocalServer;

/// <summary>Applies the highest earned bonus of each item set as a status effect.</summary>
static class SetEffects
{
    public static void Refresh(Player player)
    {
        var table = ServerTables.All.loaderItem;
        var equipped = player.Character.Equipment.ConvertAll(item => item.Row);
        HashSet<int> earned = [];
        foreach (var pieces in equipped.Where(row => row.IsSetItem()).GroupBy(row => row.setItemGroup))
            earned.Add(EffectOf([.. pieces], table.GetSetGroupItemListByGroupId(pieces.Key) ?? []));

        int[] effects = [.. table.setItemStatusEffectList!, .. table.shardSetStatusEffectList!];
        // Removes set effects that are no longer earned, because they would block weaker new ones.
        foreach (var id in effects.Where(id => !earned.Contains(id)))
            StatusEffects.Remove(player.Actor, id);
        foreach (var id in effects.Where(earned.Contains))
        {
            if (player.Actor.Ai.GetCharStatusEffect(id) is null)
                StatusEffects.Apply(player.Actor, id);
        }
    }

    /// <summary>Returns the id of the status effect that the pieces earn, or 0.</summary>
    static int EffectOf(List<ItemData> pieces, List<SetItemGroupData> steps)
    {
        if (!pieces[0].IsShard())
            return steps.Where(step => step.count <= pieces.Count).MaxBy(step => step.count)?.statusEffectId ?? 0;
        // Finds the lowest enchant level of the shards. An empty shard slot counts as level 0.
        var lowestLevel = steps.Min(step => pieces.Find(shard => (int)shard.equipSlot == step.equipValue)?.enchantNum ?? 0);
        if (lowestLevel == 0)
            return 0;
        return steps.Find(step => step.enchantNum == lowestLevel)?.statusEffectId ?? 0;
    }
}
