using Engine;

namespace VYRClient;

public class ReloadScene : Component;
