namespace VYRClient;

/// <summary>No longer does anything, and never ends.</summary>
public class SendCheatEvent : ScenarioTask;
