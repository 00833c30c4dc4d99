namespace VYRClient.EffectSystem;

public class Octree<T>;
