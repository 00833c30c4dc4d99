namespace Builder.Models;

/// <summary>Up to four bones, one a byte from the lowest on, and how much the vertex follows each.</summary>
public readonly record struct Follow(uint Bones, uint Weights)
{
    public int Bone(int i) => (int)((Bones >> (i * 8)) & 255);

    public float Weight(int i) => ((Weights >> (i * 8)) & 255) / 255f;
}
