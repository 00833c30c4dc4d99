namespace VYRClient;

/// <summary>Plays the animation named <see cref="eventAction"/> on a character.</summary>
public class EventActionCharacter : iActionCharacter
{
    public string eventAction = "";

    protected override string GetActionName() => eventAction;
    protected override void Play(ZoneCharacterControl character, string actionName) => character.PlayEventAction(actionName);
}
