/*
 * Sets the contract for a quest step: subclasses name their event type and supply the enter, play,
 * pause, stop and exit handlers, while EventComplete reports false until overridden.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Watches one step of a quest.</summary>
public abstract partial class QuestEvent // TODO(Quest)
{
    protected Quest? _quest;
    protected bool _completed;

    public abstract eQuestEventType EventType { get; }

    public virtual bool EventComplete() => false; // TODO(Quest)
    public virtual void OnExcute(bool instance) { }
    public abstract void OnEnter();
    public abstract void OnExit();
    public abstract void OnPlay();
    public abstract void OnPause();
    public abstract void OnStop();
}
