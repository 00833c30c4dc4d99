namespace LocalServer;

/// <summary>An undecided battle for a castle or manor, stored so that it survives a restart.</summary>
public abstract class SavedBattle
{
    public int EventId { get; set; }
    public DateTime Start { get; set; }
    public DateTime End { get; set; }

    /// <summary>Returns <paramref name="saved"/> if it belongs to the event <paramref name="phase"/>, otherwise the state of a new battle.</summary>
    internal static T ResumeOrBegin<T>(RunningEvent phase, T? saved) where T : SavedBattle, new() =>
        saved?.Start == phase.Start ? saved : new T { EventId = phase.Row.Id, Start = phase.Start, End = phase.End };

    /// <summary>Returns the event to which the battle belongs, if that event is over at <paramref name="now"/>. Otherwise null.</summary>
    internal RunningEvent? PhaseIfOver(DateTime now) => End <= now && ServerTables.All.loaderEvent.GetSvrEvent(EventId) is { } row ? new(row, Start, End) : null;

    internal static int DamageOf(Actor? actor) => actor is null ? 0 : actor.Record.maxHP - actor.Record.currentHP;

    internal static void RestoreDamage(Actor actor, int damage) => actor.Ai.SetCurrentHP(Math.Max(1, actor.Record.maxHP - damage));
}
