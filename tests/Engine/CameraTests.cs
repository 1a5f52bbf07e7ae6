/*
 * Checks that projecting a point to the screen and casting a ray back from there agree, for flat
 * and perspective cameras.
 */
namespace Rosette.Tests;

public class CameraTests
{
    // Partly off the screen, as while a screen slides in.
    private static readonly Box View = new(-60, -100, 180, -220);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ray_behind_a_point_of_the_screen_meets_what_is_seen_there(bool flat)
    {
        Camera camera = Camera.LookAt(new(4, 5, 9), new(0, 1, 0), flat ? 4 : 0.4f) with { Flat = flat };
        var horse = new Vector3(1, 0.5f, -2);

        Ray ray = camera.Behind(camera.ToScreen(horse, View)!.Value, View);

        // The ray aims at the centre, so it must enter the sphere one radius, 0.5, before it; the
        // sphere 3 higher must be missed.
        float distance = ray.ToSphere(horse, 0.5f)!.Value;
        Assert.Equal(0.5f, (ray.From + ray.Way * distance - horse).Length(), 0.01);
        Assert.Null(ray.ToSphere(horse + new Vector3(0, 3, 0), 0.5f));
    }

    [Fact]
    public void What_lies_behind_the_eye_is_not_seen() =>
        Assert.Null(Camera.LookAt(Vector3.Zero, -Vector3.UnitZ, 0.4f).ToScreen(Vector3.UnitZ, View));
}
