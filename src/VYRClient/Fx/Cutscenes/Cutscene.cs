/*
 * Describes a timeline by its length and default stop mode, and declares the wrap modes that
 * PlayCutsceneBaseActionTask also takes as a parameter.
 */
using Engine;

namespace VYRClient;

/// <summary>A timeline of actors and cameras.</summary>
public partial class Cutscene : Component
{
    public enum WrapMode { Once, Loop, PingPong }
    public enum StopMode { Skip, Rewind, Hold, SkipRewindNoUndo }

    public float length;
    public StopMode defaultStopMode;

    public void SetGroupActorOfName(string groupName, SceneObject actor) { } // TODO(Effects)
    public void Play(float startTime, float endTime, WrapMode wrapMode, Action onFinished) { } // TODO(Effects)
}
