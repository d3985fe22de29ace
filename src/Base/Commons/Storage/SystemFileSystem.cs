using Orvane.Engine;

namespace Orvane.Commons;

public class SystemFileSystem : OrvaneObject, IFileSystem
{
    public string[] GetFiles(string dir, string pattern) => Directory.GetFiles(dir, pattern);

    public bool Exists(string dir) => Directory.Exists(dir);

    public void CreateDirectory(string dir) => Directory.CreateDirectory(dir);

    public void DeleteFile(string path) => File.Delete(path);

    public byte[] ReadAllBytes(string path) => File.ReadAllBytes(path);

    public void WriteAllBytes(string path, byte[] bytes) => Files.Write(path, bytes);
}
