using Engine;

namespace VYRClient;

public class SetResolution : Component;
