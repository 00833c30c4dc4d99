using Engine;

namespace VYRClient;

public class EventTest : Component;
