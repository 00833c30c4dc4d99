using VYRShareLib;

namespace LocalServer;

/// <summary>The place, quests and death with which a character continues after a lost connection.</summary>
/// <param name="Steps">the quests of the instanced zone, with their progress</param>
/// <param name="Fall">names the killer and the lost items if the character was dead; otherwise null</param>
sealed record ReconnectState(Place Place, List<Quest> Steps, SC_ItemDrop? Fall);
