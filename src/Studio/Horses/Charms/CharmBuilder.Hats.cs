using System.Numerics;

namespace Rosette.Studio;

public sealed partial class CharmBuilder
{
    /// <summary>It is as pointed as an ear, so it sits further ahead than other hats and leaves both free.</summary>
    private void PartyHat()
    {
        Sit(0.068f, 0.120f, -0.010f, -5, -8);
        Cone(new RingPaint(charm.Color, charm.Trim, 5), 0, 0.165f, 0.062f, 0.006f);
        Ball(trim, 0, 0.170f, 0, 0.022f, 0.022f, 0.022f);
        Cone(trim, -0.002f, 0.014f, 0.068f, 0.066f);
    }

    private void TopHat()
    {
        SitAsHat();
        Cone(cloth, 0, 0.010f, 0.096f, 0.096f);
        Cone(cloth, 0.002f, 0.112f, 0.058f, 0.066f, 0.008f, blend: 0.01f);
        Cone(trim, 0.010f, 0.024f, 0.061f, 0.063f);
    }

    private void Bowler()
    {
        SitAsHat();
        Cone(cloth, 0, 0.010f, 0.094f, 0.094f);
        Ball(cloth, 0, 0.016f, 0, 0.066f, 0.068f, 0.062f, blend: 0.016f);
        Cone(trim, 0.008f, 0.020f, 0.068f, 0.067f);
    }

    private void StrawHat()
    {
        SitAsHat();
        Cone(cloth, 0, 0.010f, 0.128f, 0.120f);
        Cone(new RingPaint(charm.Color, charm.Color * 0.82f, 9), 0.004f, 0.060f, 0.072f, 0.058f, 0.014f, blend: 0.012f);
        Cone(trim, 0.010f, 0.020f, 0.074f, 0.070f);
        Daisy(0.045f, 0.028f, 0.058f, 0.7f, new PlainPaint(Paint.Rgb(0xFFFFFF), 0.6f, 0.3f));
    }

    private void SailorCap()
    {
        SitAsHat();
        Cone(cloth, 0, 0.040f, 0.074f, 0.078f);
        Ball(trim, 0, 0.054f, 0, 0.090f, 0.022f, 0.086f);
        Ball(cloth, 0, 0.078f, 0, 0.018f, 0.014f, 0.018f);
        Strand(cloth, 0.35f, (-0.052f, 0.012f, 0.02f, 0.012f), (-0.085f, -0.02f, 0.035f, 0.014f), (-0.105f, -0.065f, 0.04f, 0.012f));
    }

    private void RainHat()
    {
        SitAsHat();
        // The brim slopes down and reaches far back, so that the rain runs off.
        Cone(cloth, -0.016f, 0.026f, 0.118f, 0.066f, 0.006f, x: -0.012f);
        Ball(cloth, 0, 0.010f, 0, 0.064f, 0.066f, 0.062f, blend: 0.02f);
        Cone(trim, 0.014f, 0.012f, 0.066f, 0.065f);
    }

    private void BobbleHat()
    {
        SitAsHat();
        Ball(new RingPaint(charm.Color, charm.Trim, 4), 0, 0.008f, 0, 0.072f, 0.084f, 0.070f);
        Cone(trim, -0.010f, 0.034f, 0.076f, 0.074f, 0.014f);
        Ball(trim, -0.004f, 0.102f, 0, 0.029f, 0.029f, 0.029f);
    }

    private void Lamp()
    {
        SitAsHat();
        Cone(cloth, 0, 0.012f, 0.086f, 0.082f);
        Ball(cloth, 0, 0.010f, 0, 0.070f, 0.062f, 0.066f, blend: 0.012f);
        Ball(cloth, 0, 0.036f, 0, 0.074f, 0.044f, 0.010f, blend: 0.01f);
        Ball(metal, 0.064f, 0.034f, 0, 0.016f, 0.026f, 0.026f);
        Ball(new GlowPaint(Paint.Rgb(0xFFF3B0), 1.2f), 0.076f, 0.034f, 0, 0.012f, 0.020f, 0.020f);
    }

    /// <summary>A wide brim, turned up on one side, and long feathers.</summary>
    private void Cavalier()
    {
        Sit(0.022f, 0.120f, 0.006f, 24, 13);
        Ball(cloth, 0, 0.004f, 0, 0.142f, 0.016f, 0.118f);
        Ball(cloth, 0.01f, 0.032f, -0.096f, 0.095f, 0.046f, 0.012f, blend: 0.03f);
        Cone(cloth, 0.004f, 0.070f, 0.068f, 0.056f, 0.018f, blend: 0.014f);
        Cone(metal, 0.014f, 0.016f, 0.070f, 0.068f);

        // Several straight feathers: a single bent one would be a horn.
        for (int i = 0; i < 3; i++)
        {
            Strand(i == 1 ? cloth : trim, 0.4f, (0.050f, 0.030f, 0.064f, 0.010f), (-0.030f, 0.098f - 0.018f * i, 0.078f, 0.026f),
                (-0.122f, 0.150f - 0.045f * i, 0.080f, 0.026f), (-0.212f, 0.178f - 0.077f * i, 0.074f, 0.003f));
        }
    }

    private void Mortarboard()
    {
        SitAsHat();
        Cone(cloth, -0.004f, 0.040f, 0.064f, 0.062f);
        parts.Add(new BoxSolid(
            rig, Bone.Head, At(0, 0.042f, 0), new Vector3(0.096f, 0.006f, 0.096f) * K, Matrix4x4.CreateRotationY(0.5f) * axes)
        { Paint = cloth, Layer = Layer.Charm, Blend = 0.003f });
        Ball(metal, 0, 0.052f, 0, 0.012f, 0.008f, 0.012f);
        Strand(
            trim, 1,
            (0, 0.054f, 0, 0.005f),
            (0.04f, 0.054f, 0.070f, 0.005f),
            (0.045f, 0.030f, 0.094f, 0.006f),
            (0.047f, -0.020f, 0.096f, 0.013f));
    }

    private void WizardHat()
    {
        SitAsHat();
        Cone(cloth, 0, 0.010f, 0.112f, 0.104f);
        Strand(
            new StarPaint(charm.Color, charm.Trim),
            1,
            (0, 0.000f, 0, 0.070f),
            (-0.006f, 0.085f, 0, 0.045f),
            (-0.030f, 0.160f, 0, 0.024f),
            (-0.085f, 0.200f, 0.006f, 0.004f));
        Cone(trim, 0.006f, 0.020f, 0.072f, 0.067f);
    }

    private void Bonnet()
    {
        SitAsHat();
        Cone(cloth, -0.004f, 0.012f, 0.120f, 0.112f);
        Ball(cloth, -0.012f, 0.012f, 0, 0.078f, 0.062f, 0.074f, blend: 0.012f);
        Cone(trim, 0.008f, 0.018f, 0.078f, 0.074f);
        PlainPaint pink = new(Paint.Rgb(0xF2709C), 0.6f, 0.3f), blue = new(Paint.Rgb(0x6FA8F0), 0.6f, 0.3f),
            white = new(Paint.Rgb(0xFFFFFF), 0.6f, 0.3f);
        Daisy(0.065f, 0.026f, 0.045f, 0.95f, pink);
        Daisy(0.020f, 0.030f, 0.082f, 0.8f, white);
        Daisy(0.080f, 0.022f, -0.012f, 0.75f, blue);
    }
}
