using Engine;

namespace VYRClient;

/// <summary>Marks a description of the lobby for the scene's editors.</summary>
public class LobbyDescription : Component;
