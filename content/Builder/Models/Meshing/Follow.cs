namespace Builder.Models;

/// <summary>Up to four bones that move a vertex, and their weights. Each has one byte, from the lowest on; the weights add up to 255.</summary>
public readonly record struct Follow(uint Bones, uint Weights)
{
    public int Bone(int i) => (int)((Bones >> (i * 8)) & 255);

    public float Weight(int i) => ((Weights >> (i * 8)) & 255) / 255f;
}
