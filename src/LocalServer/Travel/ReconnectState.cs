using VYRShareLib;

namespace LocalServer;

/// <summary>Where and how a character lost its connection. It continues from this state.</summary>
/// <param name="Steps">the quests of the instanced zone, with their progress</param>
/// <param name="Fall">names the killer and the lost items if the character was dead; otherwise null</param>
sealed record ReconnectState(Place Place, List<Quest> Steps, SC_ItemDrop? Fall);
