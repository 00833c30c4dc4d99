namespace Engine;

public class GraphOwner : Component; // TODO(Triggers)
