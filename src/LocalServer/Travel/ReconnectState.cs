using VYRShareLib;

namespace LocalServer;

/// <summary>What a lost connection has interrupted.</summary>
/// <param name="Steps">the instance's quests with their progress</param>
/// <param name="Fall">the character's killer and what it lost, if it died</param>
sealed record ReconnectState(Place Place, List<Quest> Steps, SC_ItemDrop? Fall);
