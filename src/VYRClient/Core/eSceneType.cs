/*
 * Names the kinds of scene; UnloadScene passes __MAX__ as a placeholder type.
 */
namespace VYRClient;

public enum eSceneType { Loading, Login, Lobby, LobbyCreate, Zone, __MAX__ }
