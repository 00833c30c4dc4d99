namespace Builder.Models;

public readonly record struct Triangle(int A, int B, int C, int Tone);
