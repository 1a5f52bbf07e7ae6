namespace Rosette.Client.Racing;

/// <summary>The scarves, hats and flowers by which one knows the families of horses.</summary>
public sealed class RunnerCharms
{
    private readonly List<(string Horse, Mesh Mesh, Texture Picture)> worn = [];

    internal RunnerCharms(BinaryReader file, int bones)
    {
        for (int kinds = file.ReadInt32(); kinds > 0; kinds--)
        {
            Mesh mesh = RunnerModel.ReadMesh(file);
            mesh.BoneCount = bones;
            for (int pictures = file.ReadInt32(); pictures > 0; pictures--)
            {
                Texture picture = new(file.ReadBytes(file.ReadInt32()));
                for (int horses = file.ReadInt32(); horses > 0; horses--)
                    worn.Add((file.ReadString(), mesh, picture));
            }
        }
    }

    /// <summary>Gives a figure what the horse of this name wears on its card.</summary>
    public void Dress(Horse figure, string name)
    {
        foreach ((string horse, Mesh mesh, Texture picture) in worn)
        {
            if (horse == name)
                figure.Add(new Charm(figure, mesh, picture));
        }
    }

    /// <summary>It moves, fades and flashes with its horse.</summary>
    private sealed class Charm : Body
    {
        private readonly Horse horse;

        public Charm(Horse horse, Mesh mesh, Texture picture)
        {
            this.horse = horse;
            (Mesh, Picture, Gloss) = (mesh, picture, horse.Gloss);
        }

        public override void Pose(Span<Matrix4x4> bones) => horse.Pose(bones);

        protected override void LateUpdate() => (Color, Tint, SeeThrough) = (horse.Color, horse.Tint, horse.SeeThrough);
    }
}
