namespace Rosette.Engine;

/// <summary>An image made at run time: four bytes a pixel with premultiplied alpha, or one byte for a distance field.</summary>
public sealed record Pixels(int Width, int Height, int Channels, byte[] Data);
