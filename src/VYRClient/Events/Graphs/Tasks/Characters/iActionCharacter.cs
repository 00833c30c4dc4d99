using Engine;

namespace VYRClient;

/// <summary>Makes a character play an animation. The task ends after <see cref="delayTime"/> seconds.</summary>
public abstract class iActionCharacter : CharacterTask
{
    public Parameter<float> delayTime = 1;

    /// <summary>Whether the task calls <see cref="Play"/> again after <see cref="delayTime"/>, with an empty name.</summary>
    public bool closeActionFinish;

    float showTime;

    protected abstract string GetActionName();
    protected abstract void Play(ZoneCharacterControl character, string actionName);

    protected override void OnExecute()
    {
        base.OnExecute();
        showTime = delayTime.Value;
        PlayAction(show: true);
    }

    protected override void OnUpdate()
    {
        if (ElapsedTime < showTime)
            return;
        if (closeActionFinish)
            PlayAction(show: false);
        EndAction();
    }

    void PlayAction(bool show)
    {
        var character = Character;
        if (character != null)
            Play(character, show ? GetActionName() : "");
    }
}
