namespace VYRClient;

/// <summary>Does nothing, and never ends.</summary>
public class SendCheatEvent : ScenarioTask;
