namespace Builder.Models;

/// <summary>Indices and weights of up to four bones that move a vertex, one byte each.</summary>
public readonly record struct Follow(uint Bones, uint Weights)
{
    public int Bone(int i) => (int)((Bones >> (i * 8)) & 255);

    public float Weight(int i) => ((Weights >> (i * 8)) & 255) / 255f;
}
