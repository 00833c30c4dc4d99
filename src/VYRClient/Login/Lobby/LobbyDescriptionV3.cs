using Engine;

namespace VYRClient;

/// <summary>Empty component. Neither the scenes nor the code use it.</summary>
public class LobbyDescriptionV3 : Component;
