using VYRShareLib;

namespace LocalServer;

/// <summary>The place and quests with which a character continues after a lost connection, and its last death.</summary>
/// <param name="Steps">the quests of the instanced zone, with their progress</param>
/// <param name="Fall">names the killer and the lost items of the last death; null if there was none</param>
sealed record ReconnectState(Place Place, List<Quest> Steps, SC_ItemDrop? Fall);
