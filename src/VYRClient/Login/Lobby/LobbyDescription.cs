using Engine;

namespace VYRClient;

/// <summary>Empty component for objects of the lobby scene. The game does not read it.</summary>
public class LobbyDescription : Component;
