/*
 * Checks the 3D runner in two ways: that its painted skin follows the horse's record, and that its
 * motions keep it on the track. Both tests share one model, loaded once; the first counts bluish
 * pixels, the second computes the skinned vertices itself.
 */
using Rosette.Client.Racing;

namespace Rosette.Tests;

public sealed class RunnerModelTests
{
    private static readonly Color Red = new(184, 28, 24);
    private static readonly RunnerModel Model = RunnerModel.Load(GameContent.Path("course/runner.bin"));

    [Fact]
    public void A_runner_wears_what_its_record_says()
    {
        int bare = BluePixels(new NwDataRaceHorse { HairColor = 3, PartsColor = 2 });

        Assert.True(BluePixels(new NwDataRaceHorse { HairColor = 3, PartsColor = 2, Menko = 1 }) > bare + 5000);
        Assert.True(BluePixels(new NwDataRaceHorse { HairColor = 3, PartsColor = 2, Vantage = [1, 1, 0, 0] }) > bare + 1000);
        Assert.Equal(bare, BluePixels(new NwDataRaceHorse { HairColor = 3, PartsColor = 2, Star = 99, Socks = [2, 1, 0, 0] }));
    }

    [Theory]
    [InlineData("base"), InlineData("gallop"), InlineData("rush"), InlineData("encountBoss"), InlineData("spurt"), InlineData("whip")]
    [InlineData("winningRunLeftArmUp"), InlineData("winningRunRightArmUp")]
    public void A_hoof_is_never_below_the_track(string name)
    {
        Motion motion = Model.Motions[name];
        Matrix4x4[] bones = new Matrix4x4[Model.Mesh.BoneCount];
        for (float time = 0; time < motion.Length; time += 0.05f)
        {
            motion.Pose(time, bones);
            // `Bones` packs two bone indices: 0x0305 means bone 5 in the low byte and bone 3 above
            // it. The first weighs `FirstShare`, the second the rest, so the weights add up to 1.
            float lowest = Model.Mesh.Vertices.Min(corner => (
                Vector3.Transform(corner.Place, bones[corner.Bones & 255]) * corner.FirstShare +
                Vector3.Transform(corner.Place, bones[corner.Bones >> 8]) * (1 - corner.FirstShare)).Y);
            // The upper bound also catches a runner that floats.
            Assert.InRange(lowest, -0.06f, 0.2f);
        }
    }

    /// <summary>
    /// Fills empty `Socks` and `Vantage` of the given record with four zeros, then counts pixels
    /// whose third byte exceeds the first by more than 60.
    /// </summary>
    private static int BluePixels(NwDataRaceHorse horse)
    {
        (horse.Socks, horse.Vantage) = (horse.Socks is [] ? new int[4] : horse.Socks, horse.Vantage is [] ? new int[4] : horse.Vantage);
        using Mipmaps painted = Model.Skins.Paint(horse, [Red], Red).Take();
        byte[] skin = painted.Level(0).ToArray();
        return Enumerable.Range(0, skin.Length / 4).Count(i => skin[i * 4 + 2] > skin[i * 4] + 60);
    }
}
