namespace VYRClient;

/// <summary>The animation state that a character is playing, and the time that it has played.</summary>
public struct AnimationInfo
{
    /// <summary>Seconds played in the current loop.</summary>
    public float _time;
    /// <summary>The state's length in seconds.</summary>
    public float _endTime;
    /// <summary>Hash of the full path of the current animator state; 0 until a state starts.</summary>
    public int _nameHash;
    /// <summary>Id of the skill unit whose animation is playing or about to start; 0 for other animations.</summary>
    public int _skillUnitId;

    /// <summary>Whether an animation state is playing.</summary>
    public readonly bool IsVaild => _nameHash != 0;

    public void Reset() => this = default;
}
