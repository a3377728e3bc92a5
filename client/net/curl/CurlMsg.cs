using System.Runtime.InteropServices;

namespace Velto.CurlClient;

/// <summary>A message of a multi handle, laid out as libcurl does.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct CurlMsg
{
    public const int CURLMSG_DONE = 1;

    public int Message;
    public nint easyPointer;
    public CURLE result;
}
