using VYRShareLib;

namespace LocalServer;

/// <param name="Steps">The quests of the instance, as far as they had come.</param>
/// <param name="Fall">Who has killed the character, and what it lost.</param>
sealed record ReconnectState(Place Place, List<Quest> Steps, SC_ItemDrop? Fall);
