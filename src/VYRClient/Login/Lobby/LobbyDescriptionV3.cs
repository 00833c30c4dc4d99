using Engine;

namespace VYRClient;

/// <summary>Marks a description of the lobby in its third form for the scene's editors.</summary>
public class LobbyDescriptionV3 : Component;
