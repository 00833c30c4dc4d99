using VYRShareLib;

namespace LocalServer;

/// <summary>Place, quests and last death of a disconnected character, restored when it returns.</summary>
/// <param name="Steps">the quests of the instanced zone, with their progress</param>
/// <param name="Fall">message with the killer and the lost items of the last death; null if there was none</param>
sealed record ReconnectState(Place Place, List<Quest> Steps, SC_ItemDrop? Fall);
