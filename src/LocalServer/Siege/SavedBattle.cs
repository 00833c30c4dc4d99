namespace LocalServer;

/// <summary>A battle for a castle or a manor that has begun and is not decided. It goes on after a restart, or is settled if its time ran out meanwhile.</summary>
public abstract class SavedBattle
{
    public int EventId { get; set; }
    public DateTime Start { get; set; }
    public DateTime End { get; set; }

    /// <summary>The saved one if it belongs to this run of the event, else one that has just begun.</summary>
    internal static T ResumeOrBegin<T>(RunningEvent phase, T? saved) where T : SavedBattle, new() =>
        saved?.Start == phase.Start ? saved : new T { EventId = phase.Row.Id, Start = phase.Start, End = phase.End };

    /// <summary>Its run of the event, once that is over.</summary>
    internal RunningEvent? OverAt(DateTime now) => End <= now && ServerTables.All.loaderEvent.GetSvrEvent(EventId) is { } row ? new(row, Start, End) : null;

    internal static int DamageOf(Actor? actor) => actor is null ? 0 : actor.Record.maxHP - actor.Record.currentHP;

    internal static void RestoreDamage(Actor actor, int damage) => actor.Ai.SetCurrentHP(Math.Max(1, actor.Record.maxHP - damage));
}
