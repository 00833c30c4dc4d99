using Engine;

namespace VYRClient;

public class ModelLODTest : Component;
