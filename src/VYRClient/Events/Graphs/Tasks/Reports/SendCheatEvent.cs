namespace VYRClient;

/// <summary>Obsolete. The task never ends, so later tasks in a sequence do not run.</summary>
public class SendCheatEvent : ScenarioTask;
