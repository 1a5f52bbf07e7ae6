using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// Fists with four fingers and a thumb around reins and whip. The winner of a race raises one close to the camera, where a plain round end
/// is a stump.
/// </summary>
public static class Gloves
{
    private const float Finger = 0.024f, First = 0.034f;

    public static IEnumerable<Shape> Build(Rig rig, int side)
    {
        // From the wrist: ahead to the knuckles, up to the thumb, and out of the back of the hand.
        Vector3 wrist = new(0.575f, 1.790f, side * 0.088f), ahead = Vector3.Normalize(new(0.84f, 0.22f, side * -0.50f)),
            up = Vector3.Normalize(Vector3.UnitY - ahead * ahead.Y), outward = side * Vector3.Cross(ahead, up);
        GlovePaint white = new(wrist, ahead, up);
        Station At(float x, float y, float z, float thick, float broad) => new(
            side < 0 ? Bone.RiderLeftHand : Bone.RiderRightHand, wrist + ahead * x + up * y + outward * z, thick, broad);
        Tube Part(float blend, params Station[] way) =>
            new(rig, up, 1, way) { Paint = white, Layer = Layer.RiderGear, Blend = blend };

        yield return Part(0.012f, At(-0.012f, 0, 0, 0.043f, 0.043f), At(0.042f, -0.002f, 0, 0.038f, 0.054f));
        yield return Part(0.005f, At(0.012f, 0.036f, -0.018f, 0.018f, 0.018f), At(0.060f, 0.055f, -0.017f, 0.016f, 0.016f));
        for (int i = 0; i < 4; i++)
        {
            Station Joint(float x, float z) => At(0.072f - 0.005f * MathF.Abs(i - 1) + x, First - Finger * i, z, 0.017f, 0.017f);
            yield return Part(0.005f, Joint(-0.024f, 0.026f), Joint(0, 0.014f), Joint(0, -0.017f), Joint(-0.030f, -0.020f));
        }
    }

    /// <summary>Draws the lines between the fingers, for which the mesh of the course is too light.</summary>
    private sealed class GlovePaint(Vector3 wrist, Vector3 ahead, Vector3 up) : Paint
    {
        public override Finish At(in SurfacePoint p)
        {
            Vector3 q = p.Rest - wrist;
            float finger = (First - Vector3.Dot(q, up)) / Finger, line = MathF.Abs(finger - MathF.Floor(finger) - 0.5f);
            float share = finger is < 0 or > 3 ? 0 : Smooth(0.20f, 0.10f, line) * Smooth(0.034f, 0.043f, Vector3.Dot(q, ahead));
            return new(Vector3.Lerp(Rgb(0xF4F1EA), Rgb(0x7A7288), share));
        }
    }
}
