using VYRShareLib;

namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Gives it a status effect that comes from nobody else, and has viewers told.</summary>
    /// <param name="seconds">0 for those of the table.</param>
    public void AddEffect(int statusEffectId, float seconds = 0)
    {
        var row = ServerTables.All.GetStatusEffect(statusEffectId) ?? throw new ArgumentException($"There is no status effect {statusEffectId}");
        News.listStatusEffect.Add(Ai.ApplyStatusEffect(Ai, row, 0, seconds, null)!);
    }

    public void RemoveEffect(int statusEffectId)
    {
        if (Ai.RemoveCharStatusEffect(statusEffectId, true, eStatusEffectDeleteFlag.Delete) is not { } effect) return;
        // Clients need not hear of one that came in this same step.
        if (!News.listStatusEffect.Remove(effect)) News.listStatusEffect.Add(effect);
    }
}
