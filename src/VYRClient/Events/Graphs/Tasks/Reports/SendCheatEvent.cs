namespace VYRClient;

/// <summary>Obsolete task. Does nothing and never ends, so the tasks that follow it in a sequence do not run.</summary>
public class SendCheatEvent : ScenarioTask;
